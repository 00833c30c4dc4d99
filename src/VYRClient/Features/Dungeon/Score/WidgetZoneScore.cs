using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The scores of the two alliances in their battle zone.</summary>
public class WidgetZoneScore : UIVYRWidget
{
    /// <summary>Id of the battle zone, the manor of Dewmeadow.</summary>
    const int BattlefieldZone = 203;

    const int Slots = 10;

    /// <summary>Score card of each alliance. The index is the alliance's <see cref="eAllianceType"/>.</summary>
    ZoneScoreCard?[] zoneScoreCards = [];

    public static WidgetZoneScore? UI => UIManager.Find<WidgetZoneScore>();

    public static WidgetZoneScore? Show(int[] scores)
    {
        if (SceneLoader.Instance.enterZoneId != BattlefieldZone || UIManager.Open<WidgetZoneScore>() is not { } board)
            return null;
        board.SetScore(scores);
        return board;
    }

    public void SetScore(int[] scores)
    {
        var grid = GetUIEventObjectMust<Grid>("grd_score");
        for (var alliance = (int)eAllianceType.Coral; alliance <= (int)eAllianceType.Jade && alliance < scores.Length; alliance++)
        {
            if (zoneScoreCards[alliance] == null)
                zoneScoreCards[alliance] = CardGrid.Show<ZoneScoreCard>(grid.Object);
            var card = zoneScoreCards[alliance]!;
            card.allianceType = (eAllianceType)alliance;
            card.score = scores[alliance];
            card.isMyAlliance = ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().allianceId == alliance;
            card.Refresh();
        }
        grid.Reposition();
    }

    protected override void OnInit()
    {
        zoneScoreCards = new ZoneScoreCard?[Slots];
        // Sorts the cards by descending alliance id, to put Coral, the red team, on the right, as in WidgetHudManor.
        GetUIEventObjectMust<Grid>("grd_score").Order = static (left, right) => AllianceOf(right) - AllianceOf(left);

        static int AllianceOf(Transform card) => (int)card.GetComponent<ZoneScoreCard>()!.allianceType;
    }
}
