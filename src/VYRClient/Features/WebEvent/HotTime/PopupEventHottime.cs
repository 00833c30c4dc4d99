/*
 * Lists the bonuses of a hot time, one pooled card per reward. ShowUI opens the popup, returns the
 * cards of the previous call to the pool and adds a card for each reward whose event is known to
 * WebEventManager, which supplies the start and end times. A second way to fill the popup uses
 * text: CreateUIData parses rows from an effect's description, and the other RefreshEvent overload
 * writes them into fixed labels.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The bonuses of the running hot time event, with their start and end times.</summary>
public class PopupEventHottime : UIPopup1
{
    const int PoolSize = 2, FieldsOfRow = 4;

    readonly List<ListCardHottime> listCardHottime = [];

    public static PopupEventHottime? ShowUI(List<NotifyServerEventReward> listHottimeReward)
    {
        var popup = UIManager.Open<PopupEventHottime>();
        if (popup == null)
            return null;
        popup.PushAllCard();
        popup.RefreshEvent(listHottimeReward);
        return popup;
    }

    [PublicAPI] public static void HideUI() => UIManager.Hide<PopupEventHottime>();

    [PublicAPI]
    public static string? GetStatString(eStat stat) => stat switch
    {
        eStat.DropRateBonusPer or eStat.ExpBonusPer or eStat.GoldBonusPer => CharacterUtil.GetStatName(stat),
        eStat.EnchantRatePer => "강화 확율 증가율", // "increase of the enchant rate", the only name without a text key
        _ => "",
    };

    /// <summary>Parses the rows from an effect's text, "name,start,end,value&amp;name,...".</summary>
    [PublicAPI]
    public static List<UIEventData> CreateUIData(ServerEventData serverEventData)
    {
        // A text such as "Exp,10:00,12:00,50&Gold,18:00,20:00,30" gives two rows. A missing effect
        // counts as empty text, which splits into one entry with a single field and so gives no
        // rows.
        var text = DataManager.Instance.GetStatusEffect(serverEventData.actionValue) is { } effect ? Localization.Get(effect.effectDesc) : null;
        var rows = new List<UIEventData>();
        foreach (var entry in (text ?? "").Split('&'))
        {
            var fields = entry.Split(',');
            // UIEventData.Copy reads fields 0 to 3, so a shorter entry would throw there. Fields
            // after the fourth are ignored.
            if (fields.Length < FieldsOfRow)
                continue;
            var row = new UIEventData();
            row.Copy(fields);
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>Adds reward cards. Call <c>PushAllCard</c> first to remove the previous ones.</summary>
    public void RefreshEvent(List<NotifyServerEventReward> rewards)
    {
        if (!TryGetUIEventObject<Grid>("obj_grid", out var grid))
            return;
        foreach (var reward in rewards)
        {
            // The card takes its hours from this entry, so a reward whose parent event is not in
            // the dictionary gets no card.
            if (!WebEventManager.instance.dicEventInfo.TryGetValue(reward.parentsEventId, out var running))
                continue;
            var card = PopCard();
            // Both fields must be set before RefreshUI, which returns without writing any label
            // while either is null.
            card.data = reward;
            card.serverEventDatas = running;
            card.RefreshUI();
            card.SetUIParent(grid.Object, setAnchor: false);
            card.Show();
            listCardHottime.Add(card);
        }
        grid.Reposition();
    }

    /// <summary>Shows one or two events in fixed labels, instead of as cards.</summary>
    [PublicAPI]
    public void RefreshEvent(List<UIEventData> rows)
    {
        if (rows.Count == 0)
            return;
        SetVisible("obj_01", rows.Count == 1);
        SetVisible("obj_02", rows.Count > 1);
        // One row uses the labels ending in 01, two use 02_1 and 02_2. Zip stops at the shorter
        // sequence, so a third row is not shown.
        string[] suffixes = rows.Count == 1 ? ["01"] : ["02_1", "02_2"];
        foreach (var (suffix, row) in suffixes.Zip(rows))
        {
            SetLabel($"obj_name_{suffix}", Localization.Get(row.eventName));
            SetLabel($"obj_time_{suffix}", $"{row.startTimeStr}~{row.endTimeStr}");
            SetLabel($"obj_value_{suffix}", row.eventValue);
        }
    }

    public void PushAllCard() => CardPool.PushAll(listCardHottime);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            Hide();
    }

    protected override void OnInit() => CreateCardPool();

    static void CreateCardPool() => CardPool.Create<ListCardHottime>(PoolSize, card => card.PushCard());
    static ListCardHottime PopCard() => ResourceManager.PopType<ListCardHottime>();
}
