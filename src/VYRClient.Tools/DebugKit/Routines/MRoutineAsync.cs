namespace M;

public class MRoutineAsync : MRoutine;
