namespace VYRClient;

/// <summary>A pet's stat before and after its awakening.</summary>
public class ListCardPetAwakeState : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_value1", $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, st.value1)}");
        SetLabel("lbl_value2", $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, st.value2)}");
    }
}
