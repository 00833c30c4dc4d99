namespace VYRClient;

/// <summary>State of a row in a tree: collapsed (Plus), expanded (Minus) or without child rows (Leaf). Disable is not in use.</summary>
public enum eTreeCardStateType { Plus, Minus, Leaf, Disable }
