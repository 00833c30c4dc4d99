/*
 * Passes an event to a handler with the sender's key.
 */
namespace VYRClient;

public delegate void UIEventDelegate(string key, UIEventType type, UIEventObject uiEvent);
