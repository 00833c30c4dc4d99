namespace VYRClient;

/// <summary>Where a character stands in the animation state that is playing.</summary>
public struct AnimationInfo
{
    /// <summary>Seconds played in the current loop.</summary>
    public float _time;
    /// <summary>The state's length in seconds.</summary>
    public float _endTime;
    /// <summary>The state's full path as a hash, 0 for none.</summary>
    public int _nameHash;
    /// <summary>The step of a skill that it shows or is about to show, 0 for none.</summary>
    public int _skillUnitId;

    public void Reset() => this = default;
}
