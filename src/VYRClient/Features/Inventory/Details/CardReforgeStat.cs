namespace VYRClient;

/// <summary>A row in a list of reforge options, with its text before and after a change.</summary>
public class CardReforgeStat : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData row)
    {
        SetLabel("lbl_value1", row.desc1);
        SetLabel("lbl_value2", row.desc2);
    }
}
