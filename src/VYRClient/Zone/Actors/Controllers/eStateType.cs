namespace VYRClient;

/// <summary>Where a controller is: outside a chain, loading its model, at work, or on its way out.</summary>
public enum eStateType { None, Install, Process, Uninstall, __MAX__ }
