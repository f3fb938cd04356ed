namespace Corvane.Data;

/// <summary>Marks the data that an entry of a list in the menu shows.</summary>
public interface IItemModel;
