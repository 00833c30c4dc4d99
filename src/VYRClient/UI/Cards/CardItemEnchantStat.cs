/*
 * Fills the two value labels of an upgrade row, then picks the second label's colour by comparing
 * first the shown texts and then the numbers.
 */
using Engine;

namespace VYRClient;

/// <summary>A row with a stat or text before and after an upgrade.</summary>
public class CardItemEnchantStat : CardStat
{
    Color? _gainColor;

    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        var hasTexts = !string.IsNullOrEmpty(st.desc1) || !string.IsNullOrEmpty(st.desc2);
        SetLabel("lbl_value1", hasTexts ? st.desc1 : NameAndValue(st.value1));
        SetLabel("lbl_value2", hasTexts ? st.desc2 : NameAndValue(st.value2));
        var before = GetUIEventObjectMust<Label>("lbl_value1");
        var after = GetUIEventObjectMust<Label>("lbl_value2");
        // Reads the label's own colour only once, before the first recolouring. A later call could
        // otherwise take red for the gain colour.
        _gainColor ??= after.Color;
        if (after.Text == before.Text)
            after.Color = before.Color;
        else if (!hasTexts && st.value2 < st.value1)
            after.Color = color_red;
        else
            after.Color = _gainColor.Value;

        string NameAndValue(int value) => string.IsNullOrEmpty(st.statusName) ? "" : $"{st.statusName} {CharacterUtil.GetStatValue(st.statType, value)}";
    }
}
