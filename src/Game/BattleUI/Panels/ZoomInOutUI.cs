/// Shows more of the board with each press, and after the last one the natural size again.
public sealed class ZoomInOutUI : Component
{
    public int devideZoomOutNum = 2;
    public Text cameraNumText;

    int buttonTouchCount;

    public void Setup() => Show(0);

    public void OnClickZoomOutButton()
    {
        int step = buttonTouchCount + 1 > devideZoomOutNum ? 0 : buttonTouchCount + 1;
        BattleUIManager.Instance?.Battle?.ZoomBattle(step == devideZoomOutNum ? 1 : (float)step / devideZoomOutNum);
        Show(step);
    }

    void Show(int step)
    {
        buttonTouchCount = step;
        cameraNumText.Value = $"{step}";
    }
}
