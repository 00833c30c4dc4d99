namespace M;

public enum DestroyType { DONT_DESTROY, TIME_DESTROY }
