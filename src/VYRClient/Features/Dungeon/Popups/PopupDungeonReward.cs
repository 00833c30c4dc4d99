/*
 * Lists the rewards of a party or awakening dungeon and closes itself when the UI it belongs to
 * goes away. Both Show methods use Open to fill the popup and register it for Hide events, then
 * SetRefUIForShow to watch a part of another UI. It closes on btn_close, when WindowDungeon hides,
 * or when the watched part turns inactive. OnDisableUI ends both watches.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The rewards of a dungeon. Closes together with <see cref="WindowDungeon"/>.</summary>
public class PopupDungeonReward : UIPopup1
{
    int _refUIDForShow = UIManager.NullUID;
    string _refUIEventObjKeyForShow = "";

    public static void ShowPartyDungeonReward(DungeonManager.PartyDungeonInfo info, int refUIDForShow, string refUIEventObjKeyForShow)
    {
        var row = info.partyDungeonData;
        Open(Localization.Get(info.nameLocaleKey), info.infoDescLocaleKey, row.dungeonTexture, row.rewardItemIDs, row.rewardItemCounts)
            .SetRefUIForShow(refUIDForShow, refUIEventObjKeyForShow);
    }

    public static void ShowAwakeningDungeonReward(UIDungeonInfo info, AwakeningDungeonData row, int refUIDForShow, string refUIEventObjKeyForShow) =>
        Open(info.name, row.infoDesc, info.texName, row.rewardItemIDs, row.rewardItemCounts).SetRefUIForShow(refUIDForShow, refUIEventObjKeyForShow);

    /// <summary>Closes this popup as soon as the given part of another UI is hidden.</summary>
    /// <param name="uid">id of the other UI; NullUID to stop watching</param>
    /// <param name="key">key of the part; empty for any part</param>
    public void SetRefUIForShow(int uid, string key)
    {
        _refUIDForShow = uid;
        _refUIEventObjKeyForShow = key;
        if (!EventManager.IsInstall)
            return;
        var trigger = EventManager.Trigger.GetUiTrigger();
        // Removed before it is added, so repeated calls leave one subscription, and a call with
        // NullUID leaves none.
        trigger.onUIEventObjEvent -= OnUIEventObjEvent;
        if (uid != UIManager.NullUID)
            trigger.onUIEventObjEvent += OnUIEventObjEvent;
    }

    public void Close() => Hide();

    public override void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg)
    {
        // Open registers the popup for Hide events only, so the event type needs no check here.
        if (otherUI is WindowDungeon)
            Close();
    }

    public override void OnDisableUI()
    {
        // Ends the subscription, so that a later event of the old part cannot reach a popup that
        // is already disabled.
        SetRefUIForShow(UIManager.NullUID, key: "");
        if (UIManager.IsInstall)
            UIManager.Instance.RemoveUIBaseEventObserver(this);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            Close();
    }

    /// <summary>
    /// The name arrives translated from both callers, but the description arrives as a key and is
    /// translated here.
    /// </summary>
    static PopupDungeonReward Open(string? name, string? descKey, string? texName, List<int>? itemIds, List<int>? counts)
    {
        var popup = UIManager.Open<PopupDungeonReward>()!;
        popup.SetLabel("label_dungeon_name", name);
        popup.SetLabel("label_dungeon_desc", Localization.Get(descKey));
        popup.SetPicture("tex_bg", UIName.PATH_DUNGEON, texName);
        ItemSlots.ShowRewards(popup.GetUIEventObjectMust<Grid>("grid_items"), itemIds, counts);
        UIManager.Instance.AddUIBaseEventObserver(EventType.Hide, popup); // OnNotifyUIBaseEvent closes the popup when WindowDungeon hides
        return popup;
    }

    void OnUIEventObjEvent(string uiName, int uid, string key, UiTrigger.UIEventObjEventID eventID, object? arg)
    {
        // With uid 7 and key "a", only that part's Inactive event closes the popup; with an empty
        // key, an Inactive event from any part of UI 7 does.
        if (eventID == UiTrigger.UIEventObjEventID.Inactive && uid == _refUIDForShow && (_refUIEventObjKeyForShow == "" || key == _refUIEventObjKeyForShow))
            Close();
    }
}
