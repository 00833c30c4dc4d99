namespace M;

/// <summary>Runs routines one after another. Adding or removing routines does nothing while the sequence runs.</summary>
public class MRoutineSequencce : MRoutine
{
    public readonly List<IMRoutine> sequencceList = [];

    [PublicAPI] public MRoutineSequencce AddRoutine(params IMRoutine[] routines) => Change(() => sequencceList.AddRange(routines));
    [PublicAPI] public MRoutineSequencce RemoveRoutine(IMRoutine routine) => Change(() => sequencceList.Remove(routine));
    [PublicAPI] public MRoutineSequencce RemoveRoutineAt(int index) => Change(() => sequencceList.RemoveAt(index));
    [PublicAPI] public MRoutineSequencce RemoveRoutineAll(IMRoutine routine) => Change(() => sequencceList.RemoveAll(listed => listed == routine));

    public override void Dispose()
    {
        base.Dispose();
        sequencceList.Clear();
    }

    protected override void StartAdditional() => _enumerator = sequencceList.GetEnumerator();
    protected override void StopAdditional() => _enumerator = null;

    MRoutineSequencce Change(Action change)
    {
        if (state != ROUTINE_STATE.PROCESSING)
            change();
        return this;
    }
}
