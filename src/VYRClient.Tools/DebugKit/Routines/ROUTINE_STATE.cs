namespace M;

public enum ROUTINE_STATE { NONE, PROCESSING, DONE, STOP }
