namespace VYRClient;

/// <summary>Lists the chat commands for game masters.</summary>
public class WidgetCheat : UIVYRWidget;
