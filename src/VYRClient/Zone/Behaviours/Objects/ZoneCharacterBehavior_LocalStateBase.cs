namespace VYRClient;

/// <summary>Shows one effect for each of its states, which only this client knows of.</summary>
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

    /// <summary>A state without an effect shows none.</summary>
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
