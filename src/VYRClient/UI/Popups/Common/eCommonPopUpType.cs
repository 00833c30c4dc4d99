namespace VYRClient;

/// <summary>Kinds of cards in a <see cref="PopUpCommon"/>.</summary>
public enum eCommonPopUpType { None, Item, Text, ImageText }
