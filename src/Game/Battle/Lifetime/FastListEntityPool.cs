using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>The battle's pool of entity lists.</summary>
public sealed class FastListEntityPool() : FastListPool<Entity>(defaultPoolCapacity: 25, poolMaxCount: 10000, listItemsCount: 5);
