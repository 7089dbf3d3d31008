/// The monsters of a stage: the one it is named after, large, and the faces of the others.
public sealed class PreviewCast : Component
{
    /// Seconds until the first face appears, and from one to the next.
    const float Wait = 0.55f, Step = 0.09f, Pop = 0.22f;

    /// Faces that fit beside each other. More of them are smaller.
    const float InARow = 4.1f;

    public CanvasActor boss;
    public PreviewFace faceSample;

    public void Draw(int bossId, List<EnemyUIData> enemies)
    {
        var table = CharacterDataManager.Instance;
        boss.ShowWalking(bossId);
        var row = faceSample.Object.Parent!;
        faceSample.Object.Active = false;
        for (int i = row.Children.Count - 1; i > 0; i--) row.Children[i].Destroy();
        int shown = 0;
        foreach (var group in enemies)
        {
            if (group.enemyIds.Contains(bossId)) continue;
            var face = faceSample.Object.Clone(row);
            face.Active = true;
            face.Get<PreviewFace>().Draw(table.FindObject(group.enemyIds[0]), group.spawnCount);
            face.Scale = default;
            App.Tweens.Scale(face, 1, Pop).By(Ease.OutBack).After(Wait + Step * shown++);
        }
        row.Scale = Vector3.One * MathF.Min(1, InARow / MathF.Max(1, shown));
    }
}
