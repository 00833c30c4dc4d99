/*
 * Keeps the HUD's battery and network bars, its item restore, pet remix and drop buttons, and two
 * sound channels up to date. Static entry points such as UpdatePetRemixWidgetShow look up the
 * widget first and do nothing when it is not found. Two coroutines run here: an endless battery
 * refresh, started by OnEnableUI, and a countdown that hides the restore button at its end time.
 * Their handles, the two sound keys and petRemixCount are the state that the methods share.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Battery and network indicators, temporary buttons, and sounds that continue when a window closes.
public partial class WidgetHudBtn
{
    const string BtnItemRestoreUIEventKey = "btn_itemrestore";
    const int INTERNET_LEVEL = 3, BATTERY_LEVEL = 5;

    static readonly string[] BatteryBars = [.. Enumerable.Range(1, BATTERY_LEVEL).Select(n => $"spr_battery{n}")];
    static readonly string[] NetworkBars = [.. Enumerable.Range(1, INTERNET_LEVEL).Select(n => $"spr_wifi{n}")];

    Coroutine? coUpdateBatteryInfo, _coUpdateItemRestoreWidgetTime;
    /// <summary>
    /// Each channel has its own key, so a talk line and a sound effect can overlap, while a new
    /// sound on one channel stops the previous one there.
    /// </summary>
    uint _soundEffectKey, _npcTalkEffectKey;

    public int petRemixCount { get; private set; }

    public static void UpdateItemRestoreWidgetShow(bool show, DateTime? endTime)
    {
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.ShowItemRestoreWidget(show, endTime);
    }

    /// <summary>Hides the item restore button if the player can restore no more items.</summary>
    public static void UpdateItemRestoreWidgetCloseByCondition()
    {
        if (WebEventManager.instance.itemRestoreEventInfo is { setted: true } info && !info.IsPossibleRestore())
            UpdateItemRestoreWidgetShow(false, endTime: null);
    }

    public static void RequestToServerHasPetRemix() => NetworkManager.Instance.SendPacket(new CS_PetRemixList());

    public static void UpdatePetRemixWidgetShow(bool showing, int count)
    {
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.ShowPetRemixWidget(showing, count);
    }

    /// <summary>
    /// Compares the count last given to ShowPetRemixWidget with the configured maximum. Without the
    /// widget the answer is false.
    /// </summary>
    public static bool IsPetRemixFull() =>
        UIManager.Find<WidgetHudBtn>() is { } buttons && buttons.petRemixCount >= DataManager.Instance.GetConfigConstatant().maxPetRemixCount;

    /// <summary>Shows the battery's charge, or nothing on a computer without a battery.</summary>
    public void RefreshBatteryInfo()
    {
        SetVisible("obj_battery", DeviceInfo.HasBattery);
        var percent = GameManager.Instance.GetBatteryAmount();
        // Each bar stands for 20 percent, and at least one stays lit: 0 to 19 gives 1, 45 gives 3,
        // and 100 would give 6, which the clamp cuts to 5.
        ShowBars(BatteryBars, Math.Clamp((int)(percent / 20) + 1, 1, BATTERY_LEVEL));
        SetLabel("lbl_batteryPercent", $"{(int)percent}%");
    }

    /// <param name="ping">milliseconds</param>
    public void RefreshWifiInfo(long ping)
    {
        var isReachable = DeviceInfo.CanReach(NetworkManager.Instance.sessionInfo.ip ?? "");
        // A ping of 99 lights 3 bars, 100 lights 2, and 200 or more lights 1. A server that cannot
        // be reached gets no bars, whatever the ping.
        var level = ping switch { < 100 => 3, < 200 => 2, _ => 1 };
        ShowBars(NetworkBars, isReachable ? level : 0);
    }

    public void ShowItemRestoreWidget(bool show, DateTime? endTime)
    {
        SetVisible(BtnItemRestoreUIEventKey, show);
        SetLabel("label_itemrestore", "");
        // The old countdown must stop first, or it would go on writing its own time and hide the
        // button at the old end. With a null endTime no new one starts, and the button keeps the
        // state given by show.
        HudUtil.Stop(ref _coUpdateItemRestoreWidgetTime);
        if (endTime is { } end)
            _coUpdateItemRestoreWidgetTime = StartCoroutine(CoUpdateItemRestoreWidgetTime(end));
    }

    /// <summary>Shows the restore button for three minutes, for developers.</summary>
    [PublicAPI] public void ShowItemRestoreWidgetTest() => ShowItemRestoreWidget(true, GameManager.Instance.GetServerLocalTime().AddMinutes(3));

    public void ShowPetRemixWidget(bool showing, int count)
    {
        SetVisible("btn_PetRemix", showing);
        petRemixCount = count;
        SetLabel("pet_remix_btn_label", $"{Localization.Get("UI_Pet_HUD_Button")} ({petRemixCount:#,0})");
    }

    /// <summary>Shows or hides the button for items and experience lost at deaths.</summary>
    public void RefreshDrop()
    {
        var hasDrops = InventoryManager.instance.GetInventory(eInventoryType.PKDropBag).Count > 0;
        SetVisible("btn_drop", hasDrops);
        // Notifies listeners whether the button is now visible or hidden.
        EventManager.Trigger.UiEventObjListener(UIName.WIDGET_HUD_BTN, ID, "btn_drop",
            hasDrops ? UiTrigger.UIEventObjEventID.Active : UiTrigger.UIEventObjEventID.Inactive, GetUIEventObject<Widget>("btn_drop"));
    }

    public void PlaySoundEffect(int effectId) => Play("sound", ref _soundEffectKey, effectId);

    public void PlayNpcTalkSoundEffect(int effectId) => Play("npcTalk", ref _npcTalkEffectKey, effectId);

    /// <summary>Stops a sound. Does nothing if another sound has replaced it.</summary>
    public void StopSoundEffect(int effectId)
    {
        // The sound counts as replaced only while a different effect is playing on this key. If
        // nothing plays any more, the code goes on and resets the key to 0.
        var isReplaced = EffectManager.IsEffectPlay(_soundEffectKey) && !IsPlaying(_soundEffectKey, effectId);
        if (isReplaced)
            return;
        EffectManager.StopEffect(_soundEffectKey);
        _soundEffectKey = 0;
    }

    static bool IsPlaying(uint key, int effectId) => EffectManager.IsEffectPlay(key) && EffectObject.GetEffect(key)?.Data?.id == effectId;

    static void OnBtnDrop()
    {
        var now = GameManager.Instance.GetServerLocalTime();
        var waiting = 0;
        foreach (var item in InventoryManager.instance.GetInventory(eInventoryType.PKDropBag).Values)
        {
            // Marks expired items before the state is tested, so an item that ran out a moment ago
            // no longer counts as waiting.
            if (item.expireDate <= now)
                item.state = (byte)eItemState.expire;
            if (item.state == (byte)eItemState.pvpDrop)
                waiting++;
        }
        PopupHudDropItem.ShowUI(waiting);
    }

    /// <summary>Plays a sound, and stops the previous one. Does nothing if the same sound is still playing.</summary>
    void Play(string childKey, ref uint key, int effectId)
    {
        var child = GetUIEventObject(childKey);
        if (child == null || IsPlaying(key, effectId))
            return;
        EffectManager.StopEffect(key);
        key = child.PlayEffect(effectId);
    }

    void ShowBars(string[] keys, int level)
    {
        // Level 3 shows the first three keys and hides the rest; level 0 hides the whole row.
        for (var i = 0; i < keys.Length; i++)
            SetVisible(keys[i], i < level);
    }

    IEnumerator CoUpdateBatteryInfo()
    {
        while (true)
        {
            RefreshBatteryInfo();
            yield return Waiters.Seconds(60);
        }
    }

    IEnumerator CoUpdateItemRestoreWidgetTime(DateTime end)
    {
        // An end that has already passed skips the loop, so the button is hidden and the message
        // appears at once.
        while (GameManager.Instance.GetRemainClientTimeSpan(end) is { Ticks: > 0 } left)
        {
            SetLabel("label_itemrestore", TimeText.Clock(left));
            yield return Waiters.Seconds(1);
        }
        ShowItemRestoreWidget(false, endTime: null);
        Toast.Say("UI_ItemRestoration_CloseMsg");
    }
}
