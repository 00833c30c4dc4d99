using Engine;

namespace VYRClient;

/// <summary>A row of <see cref="UIZoneQuestWindow"/>. The window sets the row's texts.</summary>
public class UIQuestCard : UIVYRCard
{
    public int missionID;
    public Label uiQuestName = null!, uiQuestCondition = null!;

    public override void Delete() { }
}
