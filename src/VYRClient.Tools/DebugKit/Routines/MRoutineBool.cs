namespace M;

/// <summary>Waits until <see cref="value"/> is true.</summary>
public class MRoutineBool : MRoutine
{
    public bool value;

    public override bool Step() => ContinueUnless(value);
}
