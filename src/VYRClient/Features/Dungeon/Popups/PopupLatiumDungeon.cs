using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the dungeon behind a portal, with its rewards.</summary>
public class PopupLatiumDungeon : UIPopup1
{
    /// <summary>Actor id of the portal whose popup was opened last, for the requests to enter its dungeon.</summary>
    static int zId;

    public static bool IsShowUI() => UIManager.IsShown<PopupLatiumDungeon>();
    [PublicAPI] public static void Close() => UIManager.Hide<PopupLatiumDungeon>();

    public static void Open(int portalZId, int[]? enterZoneId)
    {
        UIManager.Open<PopupLatiumDungeon>()!.ShowReward(enterZoneId ?? []);
        zId = portalZId;
    }

    public static void EnterDungeonAfterProgressEnd() => SendObjectActive(eObjectActionType.Complete);
    public static void DeactiveProgressing() => SendObjectActive(eObjectActionType.Deactive);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key is not ("btn_close" or "btn_ready"))
            return;
        Hide();
        if (key == "btn_ready")
            SendObjectActive(eObjectActionType.Active);
    }

    static void SendObjectActive(eObjectActionType action) =>
        NetworkManager.Instance.SendPacket(new CS_ObjectAction { objectType = eObjectType.Object, objectId = zId, actionType = action });

    /// <summary>Shows the rewards of the portal's zones. Stops after the first zone for which OnlyReward returns null.</summary>
    void ShowReward(int[] enterZoneId)
    {
        var zones = enterZoneId.Select(DataManager.Instance.GetZoneSettingData).TakeWhile(zone => zone is not null).ToList();
        List<int> rewardItemIds = [];
        ItemData? prize = null;
        foreach (var zone in zones)
        {
            rewardItemIds.AddRange(zone!.GetUIRewardId()?.Where(itemId => UITables.ItemData(itemId) is not null) ?? []);
            if (DungeonUtil.OnlyReward(zone) is not { } only)
                break;
            prize = UITables.ItemData(only.rewardId) ?? prize;
        }
        if (zones.FirstOrDefault() is { } first)
        {
            SetLabel("lbl_zone", Localization.Get(first.zoneNameKey));
            var points = first.GetUsePoint();
            // The portals that cost no raid points share their daily entries.
            SetLabel("lbl_cost", points > 0
                ? Localization.Format("Dungeon_PortalPoints", points, Wallet.Of(eCurrencyType.RaidPoint))
                : Localization.Get("Dungeon_PortalEntries"));
            this.SetPicture("tex_bg", UIName.PATH_DUNGEON, $"portal_{first.zoneId}");
        }
        SetVisible("obj_prize", prize is not null);
        this.ShowInSlot("tex_reward", prize, count: 0); // 0 shows no number
        ItemSlots.ShowRewards(GetUIEventObjectMust<Grid>("obj_grid"), rewardItemIds, counts: null);
    }
}
