# The head-up display. Each "slide" stands off the screen here, and comes to rest at 0,0.
gaming  anchor=stretch
  top  anchor=stretchTop
    slide  anchor=stretchTop at=0,370
      normal : deriz/eui/head
      hard : deriz/eui/head  active=no
        awning  + Image picture=kit/awning_top_hard
        panel  + Image picture=kit/panel_small_hard
      superHard : deriz/eui/head  active=no
        awning  + Image picture=kit/awning_top_super
        panel  + Image picture=kit/panel_small_super

      bonus  at=-268,-32 size=128,48  + ClipPlayer clips=deriz/eui/counter
        plate  anchor=stretch  + Image picture=kit/counter sliceScale=0.8 touchable=no
        coin  at=-56,0 size=54,54  + Image picture=icons/coin touchable=no
        number  at=12,0 size=76,36  + Text style=counter wrap=no  + EliminateFont fontType=Digit

      # Its panels also lie behind the moves.
      targets  at=-217,-166
        place  size=238,144 tag=_TagGoals
        targetPanelNornmal
          panel_left : deriz/eui/inset
          panel_right : deriz/eui/inset  at=434,0
        targetPanelHard  active=no
          panel_left : deriz/eui/inset
          panel_right : deriz/eui/inset  at=434,0
            chilli  at=101,68 size=64,64  + Image picture=icons/chilli touchable=no
          panel_super_hard_left : deriz/eui/inset
          panel_super_hard_right : deriz/eui/inset  at=434,0
            chilli  at=76,70 size=64,64  + Image picture=icons/chilli touchable=no
            secondChilli  at=106,66 size=64,64  + Image picture=icons/chilli touchable=no
        name  at=0,46 size=190,30  + Text style=heading size=24 wrap=no  + EliminateFont fontType=Word
        oneTargets  at=0,2 active=no
          1 : deriz/eui/target
        twoTargets  at=0,2 active=no
          1 : deriz/eui/target  at=-46,0
          2 : deriz/eui/target  at=46,0
        threeTargets  at=0,2 active=no
          1 : deriz/eui/target  at=-68,0 scale=0.96
          2 : deriz/eui/target  scale=0.96
          3 : deriz/eui/target  at=68,0 scale=0.96
        fourTargets  at=0,0 active=no
          1 : deriz/eui/target  at=-78,0 scale=0.8
          2 : deriz/eui/target  at=-26,0 scale=0.8
          3 : deriz/eui/target  at=26,0 scale=0.8
          4 : deriz/eui/target  at=78,0 scale=0.8

      bear : deriz/eui/baker  at=0,-162

      moves  at=217,-166
        name  at=0,46 size=190,30  + Text style=heading size=24 wrap=no  + EliminateFont fontType=Word
        normal : deriz/eui/moves
        coin : deriz/eui/moves
          counter/interactionCount/normal  + Text style=gold
          # In place of the stars.
          hoard  at=-217,-44
            left  at=-62,0 size=76,76  + Image picture=icons/coins touchable=no
            right  at=62,0 size=76,76  + Image picture=icons/coins touchable=no
            middle  at=0,-6 size=80,80  + Image picture=icons/coins_pile touchable=no

      stars : deriz/eui/stars  at=0,-226

  bottom  anchor=bottom
    slide  anchor=centre at=0,-220
      propPanelNornmal  at=47,65 size=640,172  + Image picture=kit/panel_small touchable=no
      propPanelHard  at=47,65 size=640,172 active=no  + Image picture=kit/panel_small_hard touchable=no
      propPanelSuperHard  at=47,65 size=640,172 active=no  + Image picture=kit/panel_small_super touchable=no
      props : deriz/eui/boosters
      unfold : deriz/eui/round_button  at=-306,68
        sign  + Image picture=icons/gear

  settings  anchor=stretch active=no  + Canvas sortingLayer=Overlay order=5  + Image color=#0000008C
    # Turns the dimming from black to plum.
    glaze  anchor=stretch  + Image color=#220F37 additive touchable=no
    fold : deriz/eui/round_button  anchor=bottom at=-306,68
      sign  + Image picture=icons/gear  + ClipPlayer clips=deriz/eui/gear
    music : deriz/eui/round_button  anchor=bottom
      sign  + Image picture=icons/music
      no  size=72,72  + Image picture=icons/off
    sound : deriz/eui/round_button  anchor=bottom
      sign  + Image picture=icons/sound
      no  size=72,72  + Image picture=icons/off
    exit : deriz/eui/round_button  anchor=bottom
      background  + Image picture=kit/round_red
      background_hard  + Image picture=kit/round_red
      background_super_hard  + Image picture=kit/round_red
      sign  + Image picture=icons/exit
    musicPosition  anchor=bottom at=0,182
    soundPosition  anchor=bottom at=0,290
    exitPosition  anchor=bottom at=0,398
    hidePosition  anchor=bottomLeft at=-70,0
