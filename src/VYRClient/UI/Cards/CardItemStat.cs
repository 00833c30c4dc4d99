namespace VYRClient;

/// <summary>A row that shows a stat of one item, without a comparison.</summary>
public class CardItemStat : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        base.SetStatus(st);
        SetLabel("lbl_diff", "");
        SetVisible("spr_up", false);
        SetVisible("spr_down", false);
    }
}
