# Three columns behind a cover.
piece : deriz/objects/Block
  wave/show
    slots  + SlotsShow  + ClipPlayer clips=deriz/objects/slots
      body : deriz/objects/Art  + Sprite picture=objects/slots_body
      handle : deriz/objects/Art  at=0.653,-0.143  + Sprite picture=objects/slots_handle pivot=0.5,0.07  + ClipPlayer clips=deriz/objects/handle
      columns
        column0 : deriz/objects/Column  at=-0.422,-0.036
        column1 : deriz/objects/Column  at=-0.053,-0.036
        column2 : deriz/objects/Column  at=0.315,-0.036
      cover : deriz/objects/Art  at=-0.053,-0.036  + Sprite picture=objects/slots_cover
