namespace VYRClient;

/// <summary>Plays a different effect for each state of a character. The client sets the states.</summary>
public abstract class ZoneCharacterBehavior_LocalStateBase<T> : BehaviorBase<T> where T : ZoneCharacterBehavior_LocalStateBase<T>, new()
{
    readonly Dictionary<int, int> _localStateEffectDic = [];
    uint _effectKey;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        _localStateEffectDic.Clear();
    }

    public void SetLocalStateEffect(int stateID, int effectID) => _localStateEffectDic[stateID] = effectID;

    /// <summary>Stops the last state's effect, and plays the new state's effect, if there is one.</summary>
    public override void OnState(int stateID)
    {
        EffectManager.StopEffect(_effectKey);
        _effectKey = EffectManager.PlayEffect(_localStateEffectDic.GetValueOrDefault(stateID), Object);
    }

    protected override void OnPushToPool()
    {
        EffectManager.StopEffect(_effectKey);
        EffectManager.SetNullEffectKey(ref _effectKey);
    }
}
