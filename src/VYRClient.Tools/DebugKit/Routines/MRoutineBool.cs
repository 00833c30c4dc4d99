namespace M;

/// <summary>Waits until its owner sets the value.</summary>
public class MRoutineBool : MRoutine
{
    public bool value;

    public override bool Step() => FinishIf(value);
}
