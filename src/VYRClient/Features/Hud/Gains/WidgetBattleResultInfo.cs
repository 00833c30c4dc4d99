/*
 * Keeps at most one line per result type in a list and refills the grid from that list after a
 * change. AddInfo is the static way in: it opens the widget while no instance is held, then hands
 * the result to Add. OnInit stores the widget in the shared instance.
 */
using Engine;

namespace VYRClient;

/// <summary>Lists the player's latest gains of gold, and gains or losses of experience.</summary>
public class WidgetBattleResultInfo : UIVYRWidget
{
    /// <param name="fTime">seconds for which the line shows</param>
    public record struct stBattleResultInfo(CardBattleResultInfo.eCardBattleResultType resultType, long resultValue, float fTime);

    static WidgetBattleResultInfo? instance;

    readonly List<stBattleResultInfo> resultList = [];

    public static void AddInfo(stBattleResultInfo st)
    {
        if (instance == null)
            instance = UIManager.Open<WidgetBattleResultInfo>();
        if (instance != null)
            instance.Add(st);
    }

    public void Add(stBattleResultInfo st)
    {
        // A new result replaces the line of its type and goes last; amounts are not summed. Gold
        // 100 followed by Gold 50 leaves one line with 50.
        resultList.RemoveAll(line => line.resultType == st.resultType);
        resultList.Add(st);
        MakeGrid();
    }

    public void Remove(stBattleResultInfo st)
    {
        // Only the type is compared, so the value and time passed in don't matter.
        if (resultList.RemoveAll(line => line.resultType == st.resultType) > 0)
            MakeGrid();
    }

    protected override void OnInit() => instance = this;

    void MakeGrid() =>
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), resultList, CardBattleResultInfo.CreateCard, static (card, line) => card.battleResultInfo = line);
}
