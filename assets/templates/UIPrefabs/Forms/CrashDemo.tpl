CrashDemo : devtools/Scene  + BaseUIForm  + FirebaseCrashlyticsTester
  Window
    Head/Title  + Text text="Crash reports"
    About  + Text text="This scene fails once a second. Each failure should reach the log and the crash reports."
