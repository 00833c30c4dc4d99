namespace VYRShareLib;

/// <summary>What a model's headgear does to the hair. All but None keep the chosen colour off it while the helmet is shown.</summary>
public enum eHairType { None, Helmet, Band, NoHair, __MAX__ }
