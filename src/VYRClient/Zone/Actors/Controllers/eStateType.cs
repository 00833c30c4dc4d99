namespace VYRClient;

/// <summary>States of a controller: not in use, loading its model, ready, or being removed.</summary>
public enum eStateType { None, Install, Process, Uninstall, __MAX__ }
