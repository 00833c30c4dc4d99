using Engine;

namespace VYRClient;

/// <summary>A stat before and after an enchantment. Only a gain is green.</summary>
public class CardItemEnchantStat : CardStat
{
    Color? _gain;

    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        var isTold = !string.IsNullOrEmpty(st.desc1) || !string.IsNullOrEmpty(st.desc2);
        var isNamed = !string.IsNullOrEmpty(st.statusName);
        SetLabel("lbl_value1", isTold ? st.desc1 : isNamed ? $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, st.value1)}" : "");
        SetLabel("lbl_value2", isTold ? st.desc2 : isNamed ? $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, st.value2)}" : "");
        var before = GetUIEventObjectMust<Label>("lbl_value1");
        var after = GetUIEventObjectMust<Label>("lbl_value2");
        _gain ??= after.Color;
        after.Color = after.Text == before.Text ? before.Color : !isTold && st.value2 < st.value1 ? color_red : _gain.Value;
    }
}
