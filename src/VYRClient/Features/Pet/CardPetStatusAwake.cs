namespace VYRClient;

/// <summary>A stat bonus of an awakened pet.</summary>
public class CardPetStatusAwake : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_name", st.statusName);
        SetLabel("lbl_value", CharacterUtil.GetStatValue(st.statType, st.value1));
    }
}
