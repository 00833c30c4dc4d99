/*
 * Keeps one sight value that, while it is not 0, replaces the sight and relationship from Row;
 * effect units set and clear it, and a later one overwrites the value instead of stacking.
 */
namespace VYRShareLib;

// Confusion: the character attacks everybody in its sight.
public partial class CharacterAi
{
    public delegate void DelegateOnRemovedConfusionStatus();

    public sealed class ConfusionStatusData
    {
        /// <summary>Sight range during the confusion; 0 if the character is not confused.</summary>
        public int Sight { get; set; }

        /// <summary>
        /// The sign is dropped, so -8 gives a sight of 8, while 0 leaves the character unconfused.
        /// </summary>
        public void Set(int sight) => Sight = Math.Abs(sight);
        public bool IsDirty() => Sight != 0;
        public void Clear() => Sight = 0;
    }

    public readonly ConfusionStatusData _confusionStatusData = new();

    /// <summary>Runs once when the confusion ends.</summary>
    public DelegateOnRemovedConfusionStatus? _onRemovedConfusionStatusDelegate;

    public void OnAddConfusionStatusEffectUnit(int sight) => _confusionStatusData.Set(sight);

    public void OnRemoveConfusionStatusEffectUnit()
    {
        _confusionStatusData.Clear();
        // Emptied before the call, so that a callback registered by the listener itself is kept
        // for the next removal.
        var waiting = _onRemovedConfusionStatusDelegate;
        _onRemovedConfusionStatusDelegate = null;
        waiting?.Invoke();
    }

    public bool IsConfusion() => _confusionStatusData.IsDirty();
    public int GetConfusionSight() => _confusionStatusData.Sight;
    public int CalcSight() => IsConfusion() ? GetConfusionSight() : Row.Sight;
    public eRelationship CalcRelationship() => IsConfusion() ? eRelationship.AllEnemy : Row.GetRelationship();
}
