namespace VYRClient;

/// <summary>Plus can be opened and Minus closed; a leaf has nothing below it.</summary>
public enum eTreeCardStateType { Plus, Minus, Leaf, Disable }
