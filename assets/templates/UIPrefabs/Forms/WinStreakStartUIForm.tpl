WinStreakStartUIForm  anchor=stretch  + Canvas  + WinStreakStartUIForm kind=PopUp backdrop=Translucence
  Window : events/StartWindow
    Head/Title  + Lauguage id=10620
    Scene  + Image picture=rewards/scene_lemonade
      Teapot : rewards/streak/Teapot  at=-20,-50 scale=0.95
    Rules  + Lauguage id=10621
