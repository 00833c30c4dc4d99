using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>A line of text that fades in, stays a while and fades out.</summary>
public class CardHudActivityInfo : UICard
{
    const float FadeInSeconds = 0.2f, StaySeconds = 3.5f, FadeOutSeconds = 1.5f;

    Label uiInfo = null!;
    Coroutine? coFadeOut;

    [PublicAPI] public static CardHudActivityInfo? Open() => UIManager.Instance.CreateUI<CardHudActivityInfo>();

    [PublicAPI] public void SetInfo(string text) => uiInfo.Text = text;

    public override void Show()
    {
        base.Show();
        HudUtil.Stop(ref coFadeOut);
        coFadeOut = StartCoroutine(CoFade(GetComponent<Widget>()!));
    }

    protected override void OnInit() => uiInfo = GetUIEventObjectMust<Label>("lbl_info");

    static IEnumerator CoFade(Widget uiWidget)
    {
        const float end = FadeInSeconds + StaySeconds + FadeOutSeconds;
        for (var age = 0f; age < end; age += Clock.Delta)
        {
            // Fades in, then out. Between the fades, Alpha limits the value to 1.
            uiWidget.Alpha = Math.Min(age / FadeInSeconds, (end - age) / FadeOutSeconds);
            yield return null;
        }
        uiWidget.Alpha = 0;
    }
}
