namespace VYRClient;

/// <summary>What a skill does, beside what it will do at its next level.</summary>
public class CardSkillStat : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_value1", st.desc1);
        SetLabel("lbl_value2", st.desc2);
        SetVisible("spr_arrowNext", !string.IsNullOrEmpty(st.desc1) && !string.IsNullOrEmpty(st.desc2));
    }
}
