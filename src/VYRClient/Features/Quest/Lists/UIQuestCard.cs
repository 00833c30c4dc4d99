using Engine;

namespace VYRClient;

/// <summary>A row of <see cref="UIZoneQuestWindow"/>, which fills it.</summary>
public class UIQuestCard : UIVYRCard
{
    public int missionID;
    public Label uiQuestName = null!, uiQuestCondition = null!;

    public override void Delete() { }
}
