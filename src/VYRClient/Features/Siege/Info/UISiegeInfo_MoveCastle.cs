/*
 * Lists the castles and teleports the player to the selected one during a battle. Refresh refills
 * the cards, marks the selection and restarts a coroutine that updates the look of the two buttons
 * each second. A click passes from OnClick to MoveToPosition, which sends the move if the rules
 * allow it. Both the look and the click take their rules from IsMoveableSiegeTeleport.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The castles, with two buttons that teleport the player into a running battle.</summary>
public class UISiegeInfo_MoveCastle : SiegeTab
{
    public enum eSiegePosition { OutterPosition, SiegeTowerPosition }

    const float PressPause = 0.1f;

    Grid _grid = null!;
    Button _btnOutter = null!, _btnTower = null!;
    readonly List<CardMoveCastleSelect> _lstCastleCard = [];
    /// <summary>
    /// A castle id, not a list index. Refresh marks no card if none has this id.
    /// </summary>
    int _selectedCaslteId = 1;
    Coroutine? _coButtonUpdate;
    /// <summary>Time until which presses are ignored, in seconds of <see cref="Clock.RealTime"/>.</summary>
    float _checkInterval;

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _grid = Child<Grid>("grid_castle");
        _btnOutter = Child<Button>("btn_outter");
        _btnTower = Child<Button>("btn_tower");
        _btnOutter.IsEnabled = false;
        _btnTower.IsEnabled = false;
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        InitCastleData();
        foreach (var card in _lstCastleCard)
        {
            card.Refresh();
            card.SetSelect(card.GetCastleID == _selectedCaslteId);
        }
        // Restarts the coroutine that updates the buttons, because it ends when the page is hidden.
        StopCoroutine(_coButtonUpdate);
        _coButtonUpdate = StartCoroutine(UpdateButtonEnableState());
    }

    protected override void OnClick(string key)
    {
        var ignoredUntil = _checkInterval;
        var isTooSoon = SiegeTimeInfo.Now <= ignoredUntil;
        if (key is not ("btn_outter" or "btn_tower") || isTooSoon)
            return;
        // A press at 10.00 s blocks others up to and including 10.10 s. Ignored presses do not
        // extend the pause, but a press whose move is refused does start one.
        _checkInterval = SiegeTimeInfo.Now + PressPause;
        MoveToPosition(key == "btn_outter" ? eSiegePosition.OutterPosition : eSiegePosition.SiegeTowerPosition);
    }

    /// <summary>Fills the list of castles. Those with an owner are first.</summary>
    public void InitCastleData()
    {
        // False sorts before true, so owned castles lead. If castle 1 has no owner but 2 and 3 do,
        // the order is 2, 3, 1.
        var castles = Sieges.LstCastleInfo.OrderBy(castle => castle.guildId < 1).ThenBy(castle => castle.Id).ToList();
        // With no castle data, the cards already in the list stay as they are.
        if (castles.Count == 0)
            return;
        CardGrid.Fill(_grid, _lstCastleCard, castles, (card, castle) =>
        {
            card.EventSelect = OnSelectCastle;
            card.SetDataInfo(castle.Id, castle);
        });
    }

    public void OnSelectCastle(UICard card)
    {
        if (card is not CardMoveCastleSelect castle)
            return;
        _selectedCaslteId = castle.GetCastleID;
        // Moves the mark to the new card, as Refresh compares each card's id with the selection.
        Refresh();
    }

    /// <summary>
    /// Answers silently for the look of the buttons, or with messages for a click. The outer
    /// position needs only battle time, while the tower also needs the player to be on the
    /// defending team.
    /// </summary>
    public bool IsMoveableSiegeTeleport(eSiegePosition ePos, bool ShowMessage)
    {
        var scrolls = FreeTeleportManager.Instance;
        string? reason = null;
        if (!Sieges.TimeInfo.IsBattleTime)
            reason = "UI_Siege_NotUseTeleportMessage1";
        else if (ePos == eSiegePosition.SiegeTowerPosition && Sieges.BattleInfo.MyTeamType != eSiegeTeamType.DefenseTeam)
            reason = "UI_Siege_MoveFailMessage1";
        if (!ShowMessage)
            return reason is null && !ZonePlayer.Instance.IsBattleState && scrolls.IsCanMoveTeleport(out _);
        // Both methods show the player why the move is not possible.
        return scrolls.CheckMove() && Toast.Passes(reason);
    }

    public void MoveToPosition(eSiegePosition ePos)
    {
        var isAllowed = IsMoveableSiegeTeleport(ePos, ShowMessage: true); // if false, shows the player the reason
        // A castle without a table row has no teleport ids, so nothing is sent and the UI stays
        // open.
        if (!isAllowed || DataManager.Instance.GetCastleWarfareTable(_selectedCaslteId) is not { } row)
            return;
        ZoneUtil.SendZoneMove(eZoneMoveType.SiegeTeleport, ePos == eSiegePosition.OutterPosition ? row.commonTeleportId : row.ownerTeleportId);
        Sieges.CloseSiegeUI();
    }

    void SetButtonLooks()
    {
        UIUtil.SetButtonVisualState(_btnOutter, IsMoveableSiegeTeleport(eSiegePosition.OutterPosition, ShowMessage: false));
        UIUtil.SetButtonVisualState(_btnTower, IsMoveableSiegeTeleport(eSiegePosition.SiegeTowerPosition, ShowMessage: false));
    }

    /// <summary>
    /// Polls, because battle time and the player's combat state can change without a Refresh.
    /// </summary>
    IEnumerator UpdateButtonEnableState()
    {
        while (Object.ActiveInHierarchy)
        {
            SetButtonLooks();
            yield return Waiters.Seconds(1);
        }
    }
}
