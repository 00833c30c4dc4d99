/*
 * Shows one row of the growth panel and turns clicks on it into point changes. The card computes
 * no limits itself: Change reports its index through onClickStat, then asks PopupCharacterStatusUp
 * to change the points. The popup writes the new row back into statUp, and that setter redraws the
 * card.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A stat that the player can raise with growth points.</summary>
public class CardCharacterStatUp : UICard
{
    public const string BtnUpUIEventKey = "btn_up";

    static readonly Color color_blue = UIAssist.HexToColor("#6EFFF9FF");

    public Action<int>? onClickStat;

    /// <summary>
    /// The row is a struct, so a change must be assigned as a whole new value; that assignment
    /// triggers the redraw.
    /// </summary>
    public PopupCharacterStatusUp.stStatusUp statUp { get; set { field = value; RefreshInfo(); } }
    public bool isSelected { get; set { field = value; RefreshInfo(); } }

    public static CardCharacterStatUp CreateStatUpCard(SceneObject parent) => CardGrid.Show<CardCharacterStatUp>(parent);

    public override void Refresh() => RefreshInfo();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Both btn_down and btn_min lower the stat, since isUp is true for btn_up alone; btn_min
        // takes back all pending points.
        if (type == UIEventType.Click && key is (BtnUpUIEventKey or "btn_down" or "btn_min"))
            Change(isUp: key == BtnUpUIEventKey, isAll: key == "btn_min");
    }

    protected override void OnInit()
    {
        EventSelect = _ => Change(isUp: true, isAll: false);
        EventLongClick = _ => Change(isUp: true, isAll: true);
    }

    /// <param name="isAll">true to add or remove as many points as possible, false for one point</param>
    void Change(bool isUp, bool isAll)
    {
        onClickStat?.Invoke(index);
        if (UIManager.Find<PopupCharacterStatusUp>() is { } popupStatusUp)
            popupStatusUp.OnChangeStat(index, isUp, isMax: isAll);
    }

    void RefreshInfo()
    {
        // Without a stat or its table row, the card keeps its previous look.
        if (statUp.statId == eStat.None || PopupCharacterStatusUp.RowOf(statUp.statId) is not { } row)
            return;
        var isRaised = statUp.usedGP > 0;
        // Counts pending points too, because level includes them: pointValue 2 at level 5 shows
        // +10, and level 0 leaves the label empty.
        var gain = row.pointValue * statUp.level;
        var isAwaken = row.awakenType != 0;
        SetVisible("obj_statup_on", !isAwaken && isSelected);
        SetVisible("obj_statup_off", !isAwaken && !isSelected);
        SetVisible("obj_statup_on_awaken", isAwaken && isSelected);
        SetVisible("obj_statup_off_awaken", isAwaken && !isSelected);
        SetLabelColor("lbl_stat_name", CharacterUtil.GetStatName(statUp.statId) ?? "", isRaised ? CardStat.color_white : CardStat.color_gray);
        SetLabelColor("lbl_stat_value", gain < 1 ? "" : $"+{gain}", isRaised ? CardStat.color_green : CardStat.color_gray);
        SetLabelColor("lbl_step", $"{statUp.level}", isRaised ? color_blue : CardStat.color_gray);
        // Turns blue when pending points have brought the stat to its maximum; a stat already
        // there without pending points stays white.
        SetLabelColor("lbl_max_step", isSelected ? $"/{row.maxGrowLv}" : "", isRaised && statUp.level >= row.maxGrowLv ? color_blue : CardStat.color_white);
    }
}
