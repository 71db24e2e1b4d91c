EndlessTreasureItemA1 : commerce/TreasureCell  size=460,250
  + EndlessTreasureItemA scale=0.85 scale2=0.8 scale3=0.8 sprite1=kit/card_gold,kit/card_blue,kit/card_purple \
      sprite2=kit/plate_paper,kit/plate_inset,kit/plate_inset
  _Parent  + Row spacing=40
  _Btn  size=320,64
    _BtnTime  size=-170,-22
  _Lock  at=158,-66
