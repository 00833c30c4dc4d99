namespace VYRClient;

/// <summary>A stat bonus of a pet, in one of three layouts.</summary>
public class CardPetStatus : CardStat
{
    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        var suffix = viewMode switch { eViewMode.Current => "2", eViewMode.Awaken => "3", _ => "" };
        SetLabel("lbl_name", ""); // only the layout without a suffix uses this label
        SetVisible("obj_statusCur", suffix == "2");
        SetVisible("obj_statusAwaken", suffix == "3");
        SetVisible("obj_statusAll", suffix == "");
        SetLabel($"lbl_name{suffix}", st.statusName);
        SetLabel($"lbl_value{suffix}", CharacterUtil.GetStatValue(st.statType, st.value1));
        UpdateAnchor($"lbl_value{suffix}");
    }
}
