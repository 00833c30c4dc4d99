using Engine;

namespace VYRClient;

/// <summary>The banner at the start of a wave.</summary>
public class PopupColosseumWaveAlarm : UIPopup1, IEachFrame
{
    const float Seconds = 3;

    float showtime;

    public override bool IsNews => true;

    public static void ShowWave(int wave)
    {
        if (!TellSmall("Colosseum_WaveInfoTitle", wave))
            UIManager.Open<PopupColosseumWaveAlarm>()!.SetWindowData("Colosseum_WaveInfoTitle", wave);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        showtime = Seconds;
    }

    /// <summary>The banner may not lie on what is being read: then a short message tells it.</summary>
    protected static bool TellSmall(string titleKey, int wave)
    {
        var isReading = !UIManager.Instance.IsGameInFront;
        if (isReading)
            Toast.Say(titleKey, wave);
        return isReading;
    }

    protected void SetWindowData(string titleKey, int wave)
    {
        SetSprite("img_icon", ColosseumManager.Icon);
        SetLabel("lbl_waveno", Localization.Format(titleKey, wave));
        showtime = Seconds;
        ChatManager.Instance.MakeWay(this, Seconds);
    }

    void IEachFrame.EachFrame()
    {
        if ((showtime -= Clock.Delta) > 0)
            return;
        Hide();
        OnAutoClose();
    }
}
