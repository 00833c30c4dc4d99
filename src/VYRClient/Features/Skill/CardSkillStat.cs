namespace VYRClient;

/// <summary>A skill's effects at its current level, beside those at the next level.</summary>
public class CardSkillStat : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_value1", st.desc1);
        SetLabel("lbl_value2", st.desc2);
        SetVisible("spr_arrowNext", !string.IsNullOrEmpty(st.desc1) && !string.IsNullOrEmpty(st.desc2));
    }
}
