/*
 * Shows a wave title for a few seconds and then hides itself. Opening the banner and setting its
 * data both restart the countdown that EachFrame runs down.
 */
using Engine;

namespace VYRClient;

/// <summary>The banner at the start of a wave.</summary>
public class PopupColosseumWaveAlarm : UIPopup1, IEachFrame
{
    const float Seconds = 3;

    float showtime;

    public static void ShowWave(int wave) => UIManager.Open<PopupColosseumWaveAlarm>()!.SetWindowData("Colosseum_WaveInfoTitle", wave);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        showtime = Seconds;
    }

    protected override void OnInit() => IsCanBackBtn = false;

    protected void SetWindowData(string titleKey, int wave)
    {
        SetSprite("img_icon", ColosseumManager.Icon);
        SetLabel("lbl_waveno", Localization.Format(titleKey, wave));
        // Gives a banner that is already open the full time again for its new text.
        showtime = Seconds;
    }

    void IEachFrame.EachFrame()
    {
        showtime -= Clock.Delta;
        if (showtime > 0)
            return;
        Hide();
        // Lets a subclass follow up once the time has run out.
        OnAutoClose();
    }
}
