namespace VYRClient;

/// <summary>Lists the lines that a game master can type into the chat.</summary>
public class WidgetCheat : UIVYRWidget;
