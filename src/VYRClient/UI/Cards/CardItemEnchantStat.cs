namespace VYRClient;

/// <summary>A stat before and after an enchantment.</summary>
public class CardItemEnchantStat : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        var isTold = !string.IsNullOrEmpty(st.desc1) || !string.IsNullOrEmpty(st.desc2);
        var isNamed = !string.IsNullOrEmpty(st.statusName);
        SetLabel("lbl_value1", isTold ? st.desc1 : isNamed ? $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, st.value1)}" : "");
        SetLabel("lbl_value2", isTold ? st.desc2 : isNamed ? $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, st.value2)}" : "");
    }
}
