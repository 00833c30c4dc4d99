namespace VYRClient;

/// <summary>A talk of text alone.</summary>
public class PopUpMessageNPC_00 : PopUpMessageNPCBase;
