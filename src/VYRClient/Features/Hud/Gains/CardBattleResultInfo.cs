/*
 * Shows one result line and has it removed from the list when its time is up. Setting
 * battleResultInfo redraws the card and restarts the timer, which then asks WidgetBattleResultInfo
 * to drop that entry. OnDisableUI stops the timer.
 */
using Engine;

namespace VYRClient;

/// <summary>A line with gained gold, or with gained or lost experience.</summary>
public class CardBattleResultInfo : UIVYRWidget
{
    public enum eCardBattleResultType { None, Exp, Gold, ExpDown }

    Coroutine? coRefreshTime;

    public WidgetBattleResultInfo.stBattleResultInfo battleResultInfo
    {
        get;
        set
        {
            field = value;
            RefreshInfo();
        }
    }

    public static CardBattleResultInfo CreateCard(SceneObject parent) => CardGrid.Show<CardBattleResultInfo>(parent);

    public override void OnDisableUI() => HudUtil.Stop(ref coRefreshTime);

    void RefreshInfo()
    {
        var type = battleResultInfo.resultType;
        var amount = battleResultInfo.resultValue.ToStringCurrency();
        var isGold = type == eCardBattleResultType.Gold;
        SetVisible("obj_gold", isGold);
        SetVisible("obj_exp", !isGold);
        // Lost experience is written in red without a sign; the other types get a plus.
        SetLabel(isGold ? "lbl_gold" : "lbl_exp", type == eCardBattleResultType.ExpDown ? $"[ff0000]{amount}[-]" : $"+{amount}");
        HudUtil.Stop(ref coRefreshTime);
        // A card of type None gets a delay of 0 instead of its fTime.
        coRefreshTime = Later(type == eCardBattleResultType.None ? 0 : battleResultInfo.fTime, RemoveFromList);
    }

    void RemoveFromList()
    {
        if (UIManager.Find<WidgetBattleResultInfo>() is { } list)
            list.Remove(battleResultInfo);
    }
}
