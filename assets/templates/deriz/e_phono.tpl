# The disk turns between the box and the horn.
piece : deriz/e_blocker
  wave/show/lifeChangeShow
    disk : deriz/objects/Art  + Sprite picture=objects/phonograph_disk  + ClipPlayer clips=deriz/objects/disk
    horn : deriz/objects/Art  + Sprite picture=objects/phonograph_horn_right
