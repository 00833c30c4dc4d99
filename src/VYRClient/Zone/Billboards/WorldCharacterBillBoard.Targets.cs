using Engine;
using VYRShareLib;

namespace VYRClient;

// Marks the selected character and the player's battle target, and shows HP bars.
public partial class WorldCharacterBillBoard
{
    const float LifeBarY = -45;

    static WorldCharacterBillBoard? currPicking, currBattleTarget;
    static bool lifebarProfile, lifebarDisableDebug;
    static int _activeLifebarCount;

    bool pickingOrTarget;
    float _attackerLifebarUntil = Never;
    WorldLifeBar? lifeBar;
    /// <summary>Marker of the selected character.</summary>
    WorldTargetCandidate? _tc;

    public WorldLifeBar? LifeBar => lifeBar;
    public bool IsTarget => pickingOrTarget;
    public bool IsTargetCandidate => _tc != null;

    /// <summary>Seconds for which an attacker's HP bar shows. The table's unit is 0.1 ms.</summary>
    static float _attackerLifebarViewtime => DataManager.Instance.GetConfigConstatant().AttackerMiniHPinfoView * 0.0001f;

    /// <summary>Number of visible HP bars, including the player's own, at which further attackers get no bar.</summary>
    static int _attackerLifebarViewtimeMax => DataManager.Instance.GetConfigConstatant().AttackerMiniHPinfoViewCount + 1;

    bool HasAttackerTimer => _attackerLifebarUntil != Never;

    public static void SetPicking(WorldCharacterBillBoard? newPicking)
    {
        if (newPicking == null)
            return;
        ReplaceTarget(eNameCardShowOption.Picking, ref currPicking, newPicking);
        newPicking.OnPicking();
    }

    public static void SetBattleTarget(WorldCharacterBillBoard? newTarget)
    {
        if (newTarget == null)
            return;
        ReplaceTarget(eNameCardShowOption.Battle, ref currBattleTarget, newTarget);
        newTarget.OnBattleTarget();
    }

    /// <param name="toRelease">billboard to deselect, if it is selected; null to deselect any billboard</param>
    public static void ReleasePicking(WorldCharacterBillBoard? toRelease) => ReleaseTarget(eNameCardShowOption.Picking, ref currPicking, toRelease);

    /// <param name="toRelease">billboard to release, if it is the battle target; null to release any battle target</param>
    public static void ReleaseBattleTarget(WorldCharacterBillBoard? toRelease) => ReleaseTarget(eNameCardShowOption.Battle, ref currBattleTarget, toRelease);

    /// <summary>For developers: toggles <see cref="lifebarProfile"/>. Turning it on gives all characters in view an HP bar.</summary>
    public static void SetLifebarProfile()
    {
        lifebarProfile = !lifebarProfile;
        showLifebar = lifebarProfile || GameConfig.Account is { clientSave.showLifeBar: true };
        ZoneManager.Instance.RefreshNamecardAllZCCLifebar();
    }

    /// <summary>For developers: hides all HP bars. A second call ends this.</summary>
    public static void SetLifebarDisableDebug()
    {
        lifebarDisableDebug = !lifebarDisableDebug;
        ZoneManager.Instance.RefreshNamecardAllZCCLifebar();
    }

    /// <summary>Shows or hides the HP bar after a change of the options.</summary>
    public void RefreshLifebarAttach()
    {
        if (!enable || Character is not { } zcc)
            return;
        // Closes the HP bar if the options or lifebarDisableDebug hide it. lifebarProfile overrides the options.
        if (lifebarDisableDebug || (!lifebarProfile && !showLifebar))
            CloseLifeBar();
        else if (lifebarProfile || zcc.IsMyPC || pickingOrTarget)
            SetLifebar();
    }

    public void RefreshLifeBar(int currHp, int maxHp)
    {
        if (lifeBar != null)
            lifeBar.RefreshHP(currHp, maxHp);
    }

    public void RefreshHPOnLevelUp() => UpdateHP(eStatEvent.HP);

    /// <summary>Shows this attacker's HP bar for some seconds.</summary>
    public void AttackerLifebarTimer()
    {
        var zcc = Character;
        if (!enable || !showLifebar || zcc == null || zcc.IsMyPC || !IsFighter(zcc))
            return;
        if (!HasAttackerTimer)
        {
            var mostBars = _attackerLifebarViewtimeMax;
            if (_activeLifebarCount >= mostBars)
                return;
            AddActiveNameCardOption(eNameCardShowOption.AttackMe);
            SetLifebar();
        }
        _attackerLifebarUntil = Clock.Time + _attackerLifebarViewtime;
    }

    public void CloseLifeBar()
    {
        if (lifeBar != null)
            _activeLifebarCount--;
        PushPart(ref lifeBar);
        RecordPart(eBillBoard.lifebar, isShown: false);
        if (!HasAttackerTimer)
            return;
        _attackerLifebarUntil = Never;
        namecardShowOption &= ~eNameCardShowOption.AttackMe;
        if (enable && namecardShowOption == eNameCardShowOption.None)
        {
            // Checks the character's distance in the next frame.
            _nextDistanceCheck = Clock.Time;
            RefreshNamecardActive();
        }
    }

    static bool IsFighter(ZoneCharacterControl zcc) => zcc.charAi.IsMonster() || zcc.charAi.IsUser();

    static void ReplaceTarget(eNameCardShowOption option, ref WorldCharacterBillBoard? holder, WorldCharacterBillBoard newTarget)
    {
        ReleaseTarget(option, ref holder, toRelease: null);
        newTarget.AddActiveNameCardOption(option);
        holder = newTarget;
    }

    static void ReleaseTarget(eNameCardShowOption option, ref WorldCharacterBillBoard? holder, WorldCharacterBillBoard? toRelease)
    {
        var released = holder;
        if (released == null || (toRelease != null && toRelease != released))
            return;
        // Despite its name, OnReleasePicking also removes a battle target's guild name and HP bar.
        released.OnReleasePicking();
        holder = null;
        released.RemoveActiveNameCardOption(option);
        released.Refresh();
    }

    void OnBattleTarget()
    {
        pickingOrTarget = true;
        if (!enable || Character is not { } zcc)
            return;
        if (nameCard != null)
            nameCard.SetPickingGuildName(zcc);
        if (showLifebar && IsFighter(zcc))
            SetLifebar();
    }

    void OnPicking()
    {
        // Shows the guild name and the HP bar, as for a battle target.
        OnBattleTarget();
        if (!enable || Character is not { } zcc)
            return;
        // Shows the markers above the character.
        SetupZCB(zcc);
        if (IsFighter(zcc) && !IsTargetCandidate)
            SetTargetCandidate();
    }

    void SetTargetCandidate()
    {
        _tc = PopPart<WorldTargetCandidate>(y: 0);
        RecordPart(eBillBoard.targetCandidate, isShown: true);
        _tc.PlayEffect();
    }

    void OnReleasePicking()
    {
        pickingOrTarget = false;
        if (Character is not { } zcc)
            return;
        if (nameCard != null)
            nameCard.RemoveGuildName(zcc);
        if (!HasAttackerTimer && !zcc.IsMyPC)
            CloseLifeBar();
        // Removes the marker of the selected character.
        CloseCandidate();
    }

    void CloseCandidate()
    {
        // Removes the effect of the selected character's marker.
        if (_tc != null)
            _tc.RemoveEffect();
        PushPart(ref _tc);
        RecordPart(eBillBoard.targetCandidate, isShown: false);
    }

    void SetLifebar()
    {
        if (lifeBar != null || lifebarDisableDebug || Character is not { } zcc)
            return;
        lifeBar = PopPart<WorldLifeBar>(LifeBarY);
        lifeBar.SetOwn(zcc.IsMyPC);
        lifeBar.RefreshHPImmediatly(zcc.charAi.GetCurrentHP(), zcc.charAi.GetMaxHP());
        RecordPart(eBillBoard.lifebar, isShown: true);
        _activeLifebarCount++;
    }

    void EndAttackerLifebar()
    {
        _attackerLifebarUntil = Never;
        RemoveActiveNameCardOption(eNameCardShowOption.AttackMe);
        if (!pickingOrTarget)
            CloseLifeBar();
    }

    void UpdateHP(eStatEvent statEvent)
    {
        if (statEvent is (eStatEvent.All or eStatEvent.HP) && Character is { } zcc)
            RefreshLifeBar(zcc.charAi.GetCurrentHP(), zcc.charAi.GetMaxHP());
    }

    void HandleAliveEvent(eAliveEvent aliveEvent)
    {
        if (aliveEvent == eAliveEvent.Dead && Character is { } zcc)
            RefreshLifeBar(currHp: 0, zcc.charAi.GetMaxHP());
    }
}
