namespace VYRClient;

/// <summary>Shows the guardian of a manor battle in the colour of the team that owns it.</summary>
public class ZoneCharacterBehavior_ManorScrambleGuardian : ZoneCharacterBehavior_LocalStateBase<ZoneCharacterBehavior_ManorScrambleGuardian>
{
    const int UnownedState = 0, BlueState = 1, RedState = 2;
    const int UnownedEffectId = 41472, BlueEffectId = 41470, RedEffectId = 41471;

    /// <summary>The team whose colour is shown; null before any is shown.</summary>
    ManorManager.TeamID? _ownerTeamID;

    /// <summary>The manager to whose event this behaviour listens. Stored, because <c>ManorManager.instance</c> can fail while the program ends.</summary>
    ManorManager? _manor;

    public override BehaviorID behaviorID => BehaviorID.ManorScrambleGuardian;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        SetLocalStateEffect(UnownedState, UnownedEffectId);
        SetLocalStateEffect(BlueState, BlueEffectId);
        SetLocalStateEffect(RedState, RedEffectId);
        _ownerTeamID = null;
    }

    public override bool CanInteraction() => false;

    protected override void OnEnable(bool isEnable)
    {
        if (_manor is not null)
            _manor._onUpdateManorGuardianTeamIDEvent -= OnUpdateManorGuardianTeamID;
        _manor = isEnable ? ManorManager.instance : null;
        if (_manor is null)
            return;
        OnUpdateManorGuardianTeamID(_manor.manorGuardianOwnerTeamID);
        _manor._onUpdateManorGuardianTeamIDEvent += OnUpdateManorGuardianTeamID;
    }

    void OnUpdateManorGuardianTeamID(ManorManager.TeamID ownerTeamID)
    {
        if (ownerTeamID == _ownerTeamID)
            return;
        _ownerTeamID = ownerTeamID;
        var state = ownerTeamID switch
        {
            ManorManager.TeamID.Blue => BlueState,
            ManorManager.TeamID.Red => RedState,
            _ => UnownedState,
        };
        OnState(state);
    }
}
