namespace VYRShareLib;

/// <summary>Effect of a model's headgear on the hair. For all values but None, the hair loses its chosen colour while the helmet is shown.</summary>
public enum eHairType { None, Helmet, Band, NoHair, __MAX__ }
