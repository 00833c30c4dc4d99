namespace VYRClient;

/// <summary>A row of a list of reforge options: two texts.</summary>
public class CardReforgeStat : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData row)
    {
        SetLabel("lbl_value1", row.desc1);
        SetLabel("lbl_value2", row.desc2);
    }
}
