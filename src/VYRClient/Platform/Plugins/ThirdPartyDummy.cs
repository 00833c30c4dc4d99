namespace VYRClient;

/// <summary>Does nothing. Used while no plug-in is registered.</summary>
public sealed class ThirdPartyDummy : iVYRClientThirdParty;
