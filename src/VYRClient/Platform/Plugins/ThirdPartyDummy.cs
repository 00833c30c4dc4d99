namespace VYRClient;

/// <summary>Stands in while no plug-in is there.</summary>
public sealed class ThirdPartyDummy : iVYRClientThirdParty;
