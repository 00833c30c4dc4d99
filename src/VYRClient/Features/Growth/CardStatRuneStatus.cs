namespace VYRClient;

/// <summary>The total bonus that a rune gives to a stat.</summary>
public class CardStatRuneStatus : CardStat
{
    /// <summary>Whether to highlight the stat, because the latest rune upgrade has raised it.</summary>
    public bool isOn;

    public override void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetVisible("obj_stat", !isOn);
        SetVisible("obj_stat_on", isOn);
        SetLabel("lbl_name", st.statusName);
        SetLabel("lbl_name_on", st.statusName);
        var bonus = (int)st.value3; // value3 is the sum over the rune's steps
        foreach (var key in (string[])["lbl_value", "lbl_value_rune1", "lbl_value_on"])
            SetLabel(key, $"{bonus}");
    }

    public void SetRare(int rare)
    {
        SetVisible("obj_stat_rune0", rare == 0);
        SetVisible("obj_stat_rune1", rare > 0);
    }
}
