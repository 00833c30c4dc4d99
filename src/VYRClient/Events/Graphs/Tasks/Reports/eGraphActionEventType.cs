/*
 * SendGraphEvent passes the member's name as text, so a rename changes the event.
 */
namespace VYRClient;

public enum eGraphActionEventType { Add, Remove, RemoveAdd }
