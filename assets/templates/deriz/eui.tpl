# All that a level shows around and over its board. It hangs below the board's camera; settings/eui.json has the rest.
eui  at=0,0,100 layer=EUI
  gaming  layer=EUI  + Canvas sortingLayer=Display
    gaming : deriz/eui/gaming
  cover : deriz/eui/cover  layer=EUI
  maskCamera  + Camera layers=EHole  + EliminateMask maskMaterial=deriz/mask
