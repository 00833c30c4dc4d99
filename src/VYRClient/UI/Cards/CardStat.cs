using Engine;

namespace VYRClient;

/// <summary>A row that shows a stat.</summary>
public partial class CardStat : UICard
{
    /// <summary>Which of a row's values show.</summary>
    public enum eViewMode { Current, Total, Awaken, All_Diff, Dmg_Def_Diff, Enchant }

    public eViewMode viewMode { get; set; }

    public static CardStat? CreateCard(SceneObject parent, eCardStatType type)
    {
        var card = UIManager.Instance.CreateUI(type switch
        {
            eCardStatType.CHARACTER_STAT => "Status/CardCharacterStat",
            eCardStatType.ITEM_STAT_ENCHANT => "Status/CardItemEnchantStat",
            eCardStatType.ITEM_REFORGE => UIName.CARD_REFORGE_STAT,
            _ => "Status/CardItemStat",
        }, null, type == eCardStatType.ITEM_REFORGE ? nameof(CardReforgeStat) : nameof(CardStat), true) as CardStat;
        if (card != null)
            card.SetUIParent(parent, false);
        return card;
    }

    public virtual void SetStatus(InventoryManager.stStatusUIData row)
    {
        SetLabel("lbl_name", row.statusName ?? row.desc1);
        SetLabel("lbl_value", row.statusName is null ? row.desc2 : row.value1.ToStringCurrency());
    }

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
