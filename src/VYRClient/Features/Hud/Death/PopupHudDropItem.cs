using Engine;

namespace VYRClient;

/// <summary>Tells how many items that other players have taken can still be bought back.</summary>
public class PopupHudDropItem : UIPopup2
{
    /// <summary>The player was on his way when he asked, and has not stopped since.</summary>
    bool _isWalking;

    public override bool IsNews => true;

    public static void ShowUI(int dropCount)
    {
        if (UIManager.Open<PopupHudDropItem>() is { } popup)
            popup.SetDropCount(dropCount);
    }

    public void SetDropCount(int count)
    {
        SetLabel("lbl_dropcount", Localization.Format("UICountNumber", count));
        SetLabelFromLocalize("lbl_desc", SceneLoader.Instance.GetZoneData() is { pkItemPlunder: true } ? "UI_pkserverPkItemDrop_Msg" : "UI_PkItemDrop_Msg");
    }

    public void ReleaseUI() => Hide();

    /// <summary>Who walks on has read it.</summary>
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        var player = EventManager.Trigger.GetUnitTrigger();
        _isWalking = ZonePlayer.IsInstall && ZonePlayer.Instance.IsWalkedByHand;
        player.onPlayerMoveKey -= OnMoveKey;
        player.onPlayerMoveKey += OnMoveKey;
    }

    public override void OnDisableUI()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onPlayerMoveKey -= OnMoveKey;
        base.OnDisableUI();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "spr_bg")
            Hide();
    }

    void OnMoveKey()
    {
        if (_isWalking)
            _isWalking = ZonePlayer.Instance.IsWalkedByHand;
        else
            Hide();
    }
}
