/// From chapter to chapter.
public sealed partial class UILayerCampaign
{
    public void OnPartNaviChange(int part)
    {
        var parts = CampaignPartDataManager.Instance;
        Turn(parts.FindObject(part, parts.FindObjects(part)!.Keys.Min()));
    }

    public void OnChapterNaviChange(int chapter) => Turn(CampaignPartDataManager.Instance.FindByChapterId(chapter)!);

    public void OnChapterNaviOutRange(int current, int wanted)
    {
        if (wanted < CampaignPartDataManager.MIN_CHAPTER_ID) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "FIRST_CHAPTER_CAMPAIGN".GetML());
        else if (wanted > CampaignPartDataManager.Instance.MAX_CHAPTER_ID) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "LAST_CHAPTER_CAMPAIGN".GetML());
    }

    void Turn(CampaignPartData chapter)
    {
        currentPart = chapter;
        chapterNavi.Current = chapter.chapterId;
        partDropdown.Current = chapter.partId;
        DrawList();
    }

    bool IsReached(int chapter)
    {
        if (chapter <= maxPart.chapterId) return true;
        ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "REQ_PREV_CHAPTER_CAMPAIGN".GetML());
        return false;
    }
}
