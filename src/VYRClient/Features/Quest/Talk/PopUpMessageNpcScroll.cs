namespace VYRClient;

/// <summary>A talk that is read from a scroll.</summary>
public class PopUpMessageNpcScroll : PopUpMessageNPCBase;
