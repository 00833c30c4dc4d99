namespace VYRShareLib;

public partial class CharStatusEffect
{
    const int LenaCategory = 30000;

    /// <summary>Character that applied the effect; null if unknown.</summary>
    public virtual CharacterAi? attacker { get; set; }
    public virtual bool isLog { get; set; }
    public virtual StatusEffect? statusEffect { get; set; }
    public virtual float absoluteTime { get; set; } // end, in seconds of RuleClock
    public virtual uint effectKey { get; set; } // key of the visual effect on the client
    public virtual float clientDuration { get; set; } // seconds left, counted down each frame
    public virtual int dotTickCount { get; set; }
    public long tDotApplyNext; // time of the next damage tick, set by the owner
    public virtual OnEventStatusEffect? _onRemovedDelegate { get; set; }
    public virtual OnEventStatusEffect? _onAddedDelegate { get; set; }

    public virtual eStatusEffectDeleteFlag DeleteFlag
    {
        get => (eStatusEffectDeleteFlag)deletedFlag;
        set => deletedFlag = (byte)value;
    }

    /// <summary>Sets the callbacks for both the effect's application and its removal.</summary>
    public virtual void SetOnRemovedDelegate(OnEventStatusEffect? onAdded, OnEventStatusEffect? onRemoved)
    {
        _onAddedDelegate = onAdded;
        _onRemovedDelegate = onRemoved;
    }

    public virtual void OnAdded() => _onAddedDelegate?.Invoke(this);

    public virtual void OnRemoved()
    {
        _onRemovedDelegate?.Invoke(this);
        SetOnRemovedDelegate(onAdded: null, onRemoved: null);
    }

    public virtual bool IsDeleted() => DeleteFlag == eStatusEffectDeleteFlag.Delete;
    public virtual int GetCategoryId() => statusEffect?.category ?? 0;

    /// <summary>Whether the effect is a blessing.</summary>
    public virtual bool IsLenaSE() => GetCategoryId() == LenaCategory;

    public virtual short GetCategoryLevel() => statusEffect?.level ?? 0;

    internal bool IsPaused => DeleteFlag == eStatusEffectDeleteFlag.Stop;
}
