namespace VYRClient;

/// <summary>A dialogue whose text is shown on a scroll.</summary>
public class PopUpMessageNpcScroll : PopUpMessageNPCBase;
