namespace Kv.Sugoroku;

/// <summary>The board as the player sees it.</summary>
public interface IMapView
{
    ICellView FindCellView(Cell cell);
}
