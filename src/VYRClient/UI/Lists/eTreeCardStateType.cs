namespace VYRClient;

/// <summary>State of a tree row: Plus if collapsed, Minus if expanded.</summary>
public enum eTreeCardStateType { Plus, Minus, Leaf, Disable }
