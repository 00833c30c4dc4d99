namespace VYRClient;

/// <summary>What a card of a common popup shows.</summary>
public enum eCommonPopUpType { None, Item, Text, ImageText }
