namespace VYRClient;

/// <summary>A dialogue with text only.</summary>
public class PopUpMessageNPC_00 : PopUpMessageNPCBase;
