namespace VYRClient;

/// <summary>A stat that the completed collections raise.</summary>
public class CardCollectionEffect : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_value1", st.statusName);
        SetLabel("lbl_value2", $"{st.value1}");
    }
}
