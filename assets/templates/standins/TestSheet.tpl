# Stands where the phone would show a page of its own. It is plain on purpose: nobody should take it for the game.
# The forms' camera climbs with each pop-up, so this one stands far above it.
TestSheet  + Camera order=1000000 layers=TestSheet
  Page  + Canvas  + Image color=#23283AF5
    Mark  at=0,430 size=720,76  + Image color=#FFCB1F
      Words  anchor=stretch  + Text text="TEST - nothing here is real" size=36 color=#23283A wrap=no
    Title  at=0,270 size=620,180  + Text size=46 shrink=0.5
    Buttons  at=0,140 pivot=top size=520,0  + Column spacing=24 fit
      Ok : standins/TestButton  + Image color=#2E8B4A
        Label  + Text text=OK
      Cancel : standins/TestButton
        Label  + Text text=Cancel
      Fail : standins/TestButton  + Image color=#B03A48
        Label  + Text text=Fail
      Silent : standins/TestButton
        Label  + Text text="Never answer"
