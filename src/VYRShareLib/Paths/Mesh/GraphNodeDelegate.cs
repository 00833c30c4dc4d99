/*
 * Receives the neighbours that MeshNode.GetConnections passes on, one call per connection.
 */
namespace VYRShareLib;

public delegate void GraphNodeDelegate(AStarNode node);
