using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An object that a player captures for his alliance in <see cref="_activatorTime"/> seconds.</summary>
public class ZoneCharacterBehavior_Activator : ObjectStatableBehaviorBase<ZoneCharacterBehavior_Activator>
{
    const float _activatorTime = 5, PollSeconds = 0.3f;
    const int CoralEffectId = 21072, JadeEffectId = 21073, MinutesPerHour = 60;

    uint _allianceEffectKey;

    /// <summary>Whether the request to begin the capture was sent and not answered yet.</summary>
    bool _lockActivator;

    Coroutine? _coActivating;

    public override BehaviorID behaviorID => BehaviorID.Activator;

    eAllianceType Alliance => (eAllianceType)Rules.allianceId;

    public override void OnObjectActionRefused()
    {
        _lockActivator = false;
        // Resets the capture if CoActivating has finished, because the server has then refused to complete it.
        if (_coActivating is { IsDone: true })
            ResetActivation();
    }

    protected override void OnExit()
    {
        _lockActivator = false;
        Stop(ref _coActivating);
        SetAllianceEffect(eAllianceType.None);
        base.OnExit();
    }

    protected override IEnumerator CoStartBehavior()
    {
        SetAllianceEffect(Alliance);
        var state = eObjectActionType.Wait;
        while (state != eObjectActionType.Exit)
        {
            switch (state)
            {
                case eObjectActionType.Select:
                    if (!_lockActivator)
                        RequestAction(eObjectActionType.Active);
                    // Ignores further selections until the server replies.
                    _lockActivator = true;
                    break;
                case eObjectActionType.Active:
                    _lockActivator = false;
                    _coActivating ??= _zoneCharBehavior.StartBehaviorCoroutine(CoActivating());
                    Toast.Say("UINPCActivationStart1");
                    break;
                case eObjectActionType.Deactive:
                    ResetActivation();
                    Toast.Say("UINPCActivationCancel1");
                    break;
                case eObjectActionType.Complete:
                    ResetActivation();
                    SetAllianceEffect(Alliance);
                    Toast.Say("UINPCActivationSuccess1");
                    break;
                case eObjectActionType.Failed when Alliance == eAllianceType.Neutrality:
                    ResetActivation();
                    Toast.Say("UINPCActivationFail1");
                    break;
                case eObjectActionType.Failed:
                    ResetActivation();
                    // Shows a toast with the minutes until the next full hour.
                    Toast.Say("UINPCAlreadyOccupied1", MinutesPerHour - DateTime.Now.Minute);
                    // Ends the loop, so that the object ignores the player until this behaviour is enabled again.
                    yield break;
                default:
                    yield return Waiters.Seconds(PollSeconds);
                    break;
            }
            state = NextState();
            yield return null;
        }
    }

    IEnumerator CoActivating()
    {
        var maxHP = Rules.GetMaxHP();
        for (var elapsed = Clock.Delta; elapsed < _activatorTime; elapsed += Clock.Delta)
        {
            // Shows the progress of the capture in the HP bar.
            zoneCharControl.SetHP((int)(maxHP * (elapsed / _activatorTime)), updateEvent: true);
            yield return null;
        }
        RequestAction(eObjectActionType.Complete);
    }

    void ResetActivation()
    {
        _lockActivator = false;
        Stop(ref _coActivating);
        // Fills the HP bar: SetHP reduces int.MaxValue to the maximum HP.
        zoneCharControl.SetHP(int.MaxValue, updateEvent: true);
    }

    void SetAllianceEffect(eAllianceType alliance)
    {
        _zoneCharBehavior.StopEffect(_allianceEffectKey);
        var effectId = alliance switch { eAllianceType.Coral => CoralEffectId, eAllianceType.Jade => JadeEffectId, _ => 0 };
        _allianceEffectKey = _zoneCharBehavior.PlayEffect(effectId);
    }
}
