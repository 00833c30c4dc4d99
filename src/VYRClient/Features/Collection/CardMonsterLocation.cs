namespace VYRClient;

/// <summary>A monster and the area in which it lives.</summary>
public class CardMonsterLocation : UICard
{
    public void SetFrom(string? monster, string? area)
    {
        SetMonsterInfoLabel(monster);
        SetAreaInfoLabel(area);
    }

    public void SetMonsterInfoLabel(string? text) => SetLabel("label_monster_info", text);

    public void SetAreaInfoLabel(string? text) => SetLabel("label_area_info", text);
}
