using VYRShareLib;

namespace VYRClient;

/// <summary>Shows an alliance's icon and score on the score board.</summary>
public class ZoneScoreCard : UICard
{
    public eAllianceType allianceType { get; set; }
    public int score { get; set; }
    public bool isMyAlliance { get; set; }

    public override void Refresh()
    {
        SetLabel("lbl_count", $"{score}");
        SetSprite("spr_allianceicon", AllianceManager.GetAllianceIcon(allianceType));
        SetVisible("spr_myorder", isMyAlliance);
    }
}
