/*
 * Waits for an optional delay, then shows the boss banner for two seconds and begins the boss
 * entrance.
 */
using Engine;

namespace VYRClient;

public class ShowPopupBossNameEffActionTask : DelayedTask
{
    const float _showTimeSec = 2;

    public Parameter<string> _localizationKey = "", _nameImgName = "";
    public Parameter<float> _delayTime = 0;

    /// <summary>
    /// A delay of 0 or less is due at once.
    /// </summary>
    protected override bool IsDue => _delayTime.Value <= 0 || ElapsedTime > _delayTime.Value;

    protected override void Act()
    {
        var banner = UIManager.GetUI<PopupBossNameEff>(UIManager.Instance.ShowUI(PopupBossNameEff.Path, _showTimeSec));
        if (banner != null)
            banner.Set(_localizationKey.Value ?? "", _nameImgName.Value ?? "");
        // Runs even when no banner was obtained.
        BossEntrance.Begin();
    }
}
