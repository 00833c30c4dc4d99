namespace VYRClient;

/// <summary>A stat with its bonus from completed collections.</summary>
public class CardCollectionEffect : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_value1", st.statusName);
        SetLabel("lbl_value2", $"{st.value1}");
    }
}
