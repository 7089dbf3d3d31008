/// How the tools for stages go through tile maps.
static class StageMaps
{
    extension(SceneObject stage)
    {
        /// The tile map of that name below the stage, or none.
        internal TileMap? FindMap(string name) => stage.All<TileMap>(inactiveToo: true).Find(map => map.Object.Name == name);
    }

    extension(Cells cells)
    {
        /// Each cell once, x fastest.
        internal IEnumerable<(int X, int Y)> Walk()
        {
            for (int y = cells.Y; y < cells.Top; y++)
                for (int x = cells.X; x < cells.Right; x++) yield return (x, y);
        }
    }
}
