namespace VYRClient;

/// <summary>A stat bonus of a pet, in one of three layouts.</summary>
public class CardPetStatus : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        var look = viewMode switch { eViewMode.Current => "2", eViewMode.Awaken => "3", _ => "" };
        SetLabel("lbl_name", "");
        SetVisible("obj_statusCur", look == "2");
        SetVisible("obj_statusAwaken", look == "3");
        SetVisible("obj_statusAll", look == "");
        SetLabel($"lbl_name{look}", st.statusName);
        SetLabel($"lbl_value{look}", CharacterUtil.GetStatValue(st.statType, st.value1));
        UpdateAnchor($"lbl_value{look}");
    }
}
