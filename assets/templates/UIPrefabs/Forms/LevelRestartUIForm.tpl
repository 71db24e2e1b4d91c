LevelRestartUIForm  anchor=stretch  + Canvas  + LevelRestartUIForm kind=PopUp backdrop=Translucence
  Window : levelflow/Window  at=0,-40 size=660,840
    Head/Baker  active=yes  + Image picture=baker/peek_sad
    _Target : kit/Inset  at=0,152 size=530,176
      LostLife : levelflow/LostLife  at=-168,4
      Comfort : kit/Paragraph  at=88,0 size=320,140  + Text size=30  + Lauguage id=9216
    _LevelFrontThirdOrderActivity : rewards/ladder/Ladder  at=0,152 active=no
    _SweepingCoins  at=248,238 size=72,72 active=no  + Image picture=icons/coins_pile touchable=no
      + ClipPlayer clips=levelflow/wobble
    _CollegeDoubleLabel : rewards/collect/DoubleLabel  at=206,236 active=no
    PropSlots : levelflow/PropSlots  at=0,-62
    Buttons : levelflow/PlayButtons  at=0,-268
      _Play/Label  + Text size=54  + Lauguage id=9215
