# The game gives the panel, its shadow and its glow their size.
piece : deriz/e_part
  wave/show
    fragstone  + FragstoneShow corner=objects/fragstone_corner spots=objects/fragstone_spot1,objects/fragstone_spot2 \
        prints=objects/fragstone_flower,objects/fragstone_palm,objects/fragstone_leaf,objects/fragstone_butterfly
      anima  + ClipPlayer clips=deriz/objects/fragstone
        shadow : deriz/objects/Art  active=no  + Sprite picture=objects/fragstone_panel color=#1A0F4540
        glow  active=no  + Sprite picture=kit/glow color=#FFF6C8 additive
        panel : deriz/objects/Art  + Sprite picture=objects/fragstone_panel
        decals
