namespace VYRClient;

/// <summary>State of a row in a tree: Plus is collapsed, Minus is expanded, and Leaf has no child rows.</summary>
public enum eTreeCardStateType { Plus, Minus, Leaf, Disable }
