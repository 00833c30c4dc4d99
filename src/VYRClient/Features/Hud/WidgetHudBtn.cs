namespace VYRClient;

/// <summary>The buttons of the HUD. Its children "npcTalk" and "sound" carry the sounds that go on while windows change.</summary>
public partial class WidgetHudBtn : UIVYRWidget
{
    (int Id, uint Key) _npcTalk, _sound;

    /// <summary>The widgets of the HUD are to be seen.</summary>
    public static bool bShowWidget { get; private set; } = true;

    /// <summary>Shows or hides them.</summary>
    public void OnBtnDebug()
    {
        bShowWidget = !bShowWidget;
        UIZoneHUD.EnableWidgetUI(bShowWidget, null);
    }

    /// <summary>Asks whether the player wants to leave the dungeon.</summary>
    public void OnBtnExitDungeon() { }

    /// <summary>The player has left a layer of the field that was open to few.</summary>
    public void OnExitFieldLayer() => Refresh();

    /// <param name="ping">milliseconds</param>
    public void RefreshWifiInfo(long ping) { }

    public void PlayNpcTalkSoundEffect(int effectId) => Play("npcTalk", ref _npcTalk, effectId);
    public void PlaySoundEffect(int effectId) => Play("sound", ref _sound, effectId);

    public void StopSoundEffect(int effectId)
    {
        if (_sound.Id != effectId)
            return;
        EffectManager.StopEffect(_sound.Key);
        _sound = default;
    }

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    /// <summary>What already plays there plays on.</summary>
    void Play(string key, ref (int Id, uint Key) playing, int effectId)
    {
        var child = GetUIEventObject(key);
        if (child == null || playing.Id == effectId)
            return;
        EffectManager.StopEffect(playing.Key);
        playing = (effectId, child.PlaySoundEffect(effectId));
    }
}
